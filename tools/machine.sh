# What the start and test scripts share: the system libraries of a Debian machine, and a screen where there is none.

# need PACKAGE:WHAT ...  installs the packages whose program, library or file (a pattern) is missing, or says how to
need() {
  local missing=() libraries item
  libraries=$(/sbin/ldconfig -p)
  for item; do
    command -v "${item#*:}" >/dev/null || compgen -G "${item#*:}" >/dev/null || [[ $libraries == *"${item#*:} "* ]] || missing+=("${item%%:*}")
  done
  ((${#missing[@]})) || return 0
  command -v apt-get >/dev/null || { echo "Please install what provides these first: ${missing[*]}" >&2; return 0; }
  local install="apt-get install -y --no-install-recommends ${missing[*]}" as=
  [[ $(id -u) == 0 ]] || { sudo -n true 2>/dev/null && as="sudo -n"; } || { printf 'Some system libraries are missing. Please run this once:\n  sudo %s\n' "$install" >&2; exit 1; }
  echo "Installing ${missing[*]} ..."
  { $as env DEBIAN_FRONTEND=noninteractive $install || { $as apt-get update && $as env DEBIAN_FRONTEND=noninteractive $install; }; } >/dev/null 2>&1 ||
    { printf 'The system libraries could not be installed. Please run this once:\n  sudo %s\n' "$install" >&2; exit 1; }
}

need_window() {
  [[ $(uname) == Linux ]] || return 0
  need libgl1:libGL.so.1 'libgl1-mesa-dri:/usr/lib/*/dri/swrast_dri.so' libglx-mesa0:libGLX_mesa.so.0 libx11-6:libX11.so.6 libxrandr2:libXrandr.so.2 \
    libxinerama1:libXinerama.so.1 libxcursor1:libXcursor.so.1 libxi6:libXi.so.6 libasound2:libasound.so.2
}

need_dotnet() {
  command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: install it first, then run this again." >&2; exit 1; }
}

# open_screen [FOLDER]  a virtual screen, unless there is a real one; FOLDER: its picture lies there as a file
open_screen() {
  [[ $(uname) == Linux ]] || return 0
  [[ -z ${1:-} && -n ${DISPLAY:-} ]] && return 0
  need xvfb:Xvfb
  local number
  exec {number}< <(exec Xvfb -displayfd 1 -screen 0 1920x1080x24 ${1:+-fbdir "$1"} -nolisten tcp 2>/dev/null)
  screen_process=$!
  read -r -t 20 DISPLAY <&"$number" || { echo "The virtual screen did not start." >&2; exit 1; }
  export DISPLAY=:$DISPLAY
  trap 'kill "$screen_process" 2>/dev/null || true' EXIT
}
