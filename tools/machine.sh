# What the start and test scripts share: they see to what the machine lacks, and build.

# need PACKAGE:WHAT ...  installs the packages whose program or library is missing, or says how to
need() {
  local missing=() libraries item
  libraries=$(/sbin/ldconfig -p)
  for item; do
    command -v "${item#*:}" >/dev/null || [[ $libraries == *"${item#*:} "* ]] || missing+=("${item%%:*}")
  done
  ((${#missing[@]})) || return 0
  if dpkg-query -W '*t64' >/dev/null 2>&1; then missing=("${missing[@]/%libasound2/libasound2t64}"); fi        # newer systems have renamed it
  command -v apt-get >/dev/null || { echo "Please install what provides these first: ${missing[*]}" >&2; return 0; }
  local install=(apt-get install -y --no-install-recommends "${missing[@]}") as=()
  [[ $(id -u) == 0 ]] || { sudo -n true 2>/dev/null && as=(sudo -n); } || ask "Some system libraries are missing." "${install[@]}"
  as+=(env DEBIAN_FRONTEND=noninteractive)
  echo "Installing ${missing[*]} ..."
  { "${as[@]}" "${install[@]}" || { "${as[@]}" apt-get update && "${as[@]}" "${install[@]}"; }; } >/dev/null 2>&1 ||
    ask "The system libraries could not be installed." "${install[@]}"
}

# ask WHY COMMAND ...  tells the player to run what the script may not, and ends
ask() {
  printf '%s Please run this once:\n  sudo apt-get update && sudo%s\n' "$1" "$(printf ' %q' "${@:2}")" >&2
  exit 1
}

# need_window [PACKAGE:WHAT ...]  what the game's window needs, and what else is named, so that all is installed at once
need_window() {
  [[ $(uname) == Linux ]] || return 0
  need libgl1:libGL.so.1 libglx-mesa0:libGLX_mesa.so.0 libx11-6:libX11.so.6 libxrandr2:libXrandr.so.2 libxinerama1:libXinerama.so.1 \
    libxcursor1:libXcursor.so.1 libxi6:libXi.so.6 libasound2:libasound.so.2 "$@"
}

need_dotnet() {
  PATH+=:/usr/local/share/dotnet                              # on Macs; a terminal that was open when .NET was installed doesn't know
  export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1              # starts without the system's language library, and answers in English
  export DOTNET_NOLOGO=1                                      # and without a page of welcome
  # The game's own program doesn't look for .NET on the PATH.
  DOTNET_ROOT=$(dotnet --list-sdks 2>/dev/null | sed -n '$ s|^[1-9][0-9]\.[^ ]* \[\(.*\)/sdk]$|\1|p') || true
  [[ $DOTNET_ROOT ]] || { echo "The .NET 10 SDK is missing: install it from https://dotnet.microsoft.com/download first, then run this again." >&2; exit 1; }
  export DOTNET_ROOT
}

built=artifacts/built                                         # as old as the last build's beginning

# build WHAT [OPTION ...]  compiles what has changed since the last build, whatever date it bears
build() {
  mkdir -p artifacts
  if [[ -e $built ]]; then
    # .NET goes by dates, and what is new may be dated before the last build's end: out of an archive, or changed while that build ran.
    find src content tools tests bench Directory.Build.props -type f -cnewer $built ! -newermc $built -exec touch {} + 2>/dev/null || true
  else
    # The last build broke off, and may have left half a program, or was made by other means, perhaps of newer sources than these. .NET takes
    # both for finished; without these caches it compiles again.
    rm -f artifacts/obj/*/*/*.cache
  fi
  rm -f $built
  touch $built.next                                           # before it begins: what changes meanwhile is for the next one
  dotnet build "$@" -c Release -v quiet --nologo
  mv $built.next $built 2>/dev/null || true                   # an impatient player's second ./play may have been quicker
}
