@echo off
rem Builds and starts the game. With "--balance" simple players play all levels instead, see content\levels\balance.md.
setlocal
cd /d "%~dp0"
rem The Explorer also starts it out of a zip, without the rest, or on a network, where it can't go.
if not exist src (echo Unpack the whole zip to a folder on this computer first, then start play.cmd there.& goto failed)
set DOTNET_NOLOGO=1
dotnet --list-sdks 2>nul | findstr /r "^[1-9][0-9]\." >nul || (echo The .NET 10 SDK is missing: install it from https://dotnet.microsoft.com/download first, then run this again.& goto failed)
rem The game's own program doesn't look for .NET on the PATH.
for /f "tokens=2 delims=[]" %%d in ('dotnet --list-sdks') do set "DOTNET_ROOT=%%~dpd"
if "%~1"=="--balance" (dotnet run --project bench -c Release -v quiet -- %* & exit /b)
set game=artifacts\bin\Game\release\Tolmira.exe
set machine=
rem The window has no library for Windows on ARM, which runs programs for Intel, too.
echo %PROCESSOR_ARCHITECTURE% %PROCESSOR_ARCHITEW6432% | findstr ARM64 >nul && set machine=-r win-x64 --self-contained
if defined machine set game=artifacts\bin\Game\release_win-x64\Tolmira.exe
rem The build servers of .NET would keep up to 900 MB while the game plays.
set first=
if not exist %game% set first=--disable-build-servers& echo Building the game for the first time takes about a minute and needs the internet ...
rem Where this user may not write, what somebody else has built is played.
md artifacts\attempt 2>nul
if exist %game% if not exist artifacts\attempt goto play
rd artifacts\attempt 2>nul
rem Only what is newer than the last build is a reason for another; folders tell of deleted files.
set built=artifacts\built
set newer="$ErrorActionPreference = 'Stop'; $last = (Get-Item %built%).LastWriteTime; @((Get-ChildItem src, content, tools -Recurse) + (Get-Item Directory.Build.props) | Where-Object LastWriteTime -gt $last).Count"
if exist %game% if exist %built% for /f %%n in ('powershell -NoProfile -Command %newer%') do if "%%n"=="0" goto play
rem The last build broke off, and may have left half a program, or was made by other means, perhaps of newer sources than these. .NET takes
rem both for finished; without these caches it compiles again. But if .NET runs, another start may still be building.
if not exist %built% (tasklist 2>nul | findstr /i dotnet.exe >nul || del /s /q artifacts\obj\*.cache >nul 2>nul)
del %built% 2>nul
rem Before it begins: what changes meanwhile is for the next one.
type nul >%built%.next
dotnet build src\Game -c Release -v quiet --nologo %machine% %first% || goto failed
move /y %built%.next %built% >nul
:play
if "%~1"=="--sheets" dotnet run --project tools\Bake -c Release -v quiet -- sheets %2 || goto failed
start "" %game% %*
exit /b

:failed
rem The window that a double click opens would close before anybody could read why. Explorer's call ends in: play.cmd" "
setlocal EnableDelayedExpansion
if /i "!cmdcmdline:~-11,8!"=="play.cmd" pause
exit /b 1
