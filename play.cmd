@echo off
rem Builds and starts the game.
cd /d "%~dp0"
where dotnet >nul 2>nul || (echo The .NET 10 SDK is missing: install it first, then run this again.& exit /b 1)
dotnet build src\Game -c Release -v quiet --nologo || exit /b 1
start "" artifacts\bin\Game\release\Tolmira.exe %*
