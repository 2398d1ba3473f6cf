@echo off
rem Builds everything and runs every test.
setlocal
cd /d "%~dp0"
set DOTNET_NOLOGO=1
dotnet --list-sdks 2>nul | findstr /r "^[1-9][0-9]\." >nul || (echo The .NET 10 SDK is missing: install it from https://dotnet.microsoft.com/download first, then run this again.& goto end)
rem The game's own program doesn't look for .NET on the PATH.
for /f "tokens=2 delims=[]" %%d in ('dotnet --list-sdks') do set "DOTNET_ROOT=%%~dpd"
dotnet build Tolmira.slnx -c Release -v quiet --nologo || goto end
rem Milliseconds: as the tests end they remove their files, for which the runner would only wait a tenth of a second.
set VSTEST_TESTHOST_SHUTDOWN_TIMEOUT=30000
rem When no test has begun or ended for so long, one hangs: it is ended, and named.
dotnet test tests -c Release --no-build --nologo --results-directory artifacts\tests --blame-hang-timeout 20min --blame-hang-dump-type none %*

:end
set result=%errorlevel%
rem The window that a double click opens would close before anybody could read this. Explorer's call ends in: test.cmd" "
setlocal EnableDelayedExpansion
if /i "!cmdcmdline:~-11,8!"=="test.cmd" pause
exit /b %result%
