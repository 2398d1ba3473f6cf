@echo off
rem Builds everything and runs every test.
setlocal
cd /d "%~dp0"
dotnet --version 2>nul | findstr /r "^[1-9][0-9]\." >nul || (echo The .NET 10 SDK is missing: install it first, then run this again.& exit /b 1)
rem The game's own program doesn't look for .NET on the PATH.
for /f "tokens=2 delims=[]" %%d in ('dotnet --list-sdks') do set "DOTNET_ROOT=%%~dpd"
dotnet build Tolmira.slnx -c Release -v quiet --nologo || exit /b 1
dotnet test tests -c Release --no-build --nologo %*
