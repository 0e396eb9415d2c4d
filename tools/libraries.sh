# What the scripts need: the .NET SDK, the system libraries of the game's window, and a screen where there is none.

fail() {
  echo "$*" >&2
  exit 1
}

need_sdk() {
  command -v dotnet >/dev/null || fail "Kestrune needs the .NET 10 SDK. Install it from https://dotnet.microsoft.com/download and try again."
  [ -w "${HOME:-}" ] ||
    fail "The home folder '${HOME:-}' cannot be written, where .NET keeps its packages and the game your progress." \
      "Make it writable, or name another one: HOME=/some/folder $0"
}

# ldconfig is in sbin, which is not on an ordinary Debian user's PATH. Without ldconfig, no library is reported as missing.
ldconfig=$(PATH="$PATH:/sbin:/usr/sbin" command -v ldconfig || true)
has_library() { [ -z "$ldconfig" ] || "$ldconfig" -p 2>/dev/null | grep -qF "$1"; }

# need_library PACKAGE FILE and need_program PACKAGE COMMAND collect what is missing; install_needed installs it as root, else says how.
packages=()
need_library() { has_library "$2" || packages+=("$1"); }
need_program() { command -v "$2" >/dev/null || packages+=("$1"); }

install_needed() {
  [ ${#packages[@]} -gt 0 ] || return 0
  if [ "$(id -u)" = 0 ] && command -v apt-get >/dev/null; then
    echo "Installing ${packages[*]} ..."
    apt-get update -qq
    DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${packages[@]}" >/dev/null
  else
    echo "The game needs some packages of the system. On Debian or Ubuntu:" >&2
    echo "  sudo apt-get install ${packages[*]}" >&2
    return 1
  fi
}

is_linux() { [ "$(uname)" = Linux ]; }

need_window_libraries() {
  is_linux || return 0
  need_library libfontconfig1 libfontconfig.so.1
  need_library libgl1 libGL.so.1
  need_library libegl1 libEGL.so.1
  need_library libx11-6 libX11.so.6
  need_library libxext6 libXext.so.6
  need_library libxcursor1 libXcursor.so.1
  need_library libxi6 libXi.so.6
  need_library libxrandr2 libXrandr.so.2
  need_library libxkbcommon0 libxkbcommon.so.0
}

has_screen() { ! is_linux || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# start_screen [WIDTHxHEIGHT] starts Xvfb on a free display and exports DISPLAY; stop_screen ends it. Xvfb runs in its own session, so that Ctrl+C
# reaches only the game.
start_screen() {
  # The graphics libraries print warnings without XDG_RUNTIME_DIR.
  if [ -z "${XDG_RUNTIME_DIR:-}" ]; then
    runtime_folder=$(mktemp -d)
    export XDG_RUNTIME_DIR=$runtime_folder
  fi
  local number
  number=$(mktemp)
  setsid Xvfb -displayfd 3 -screen 0 "${1:-1280x1024}x24" -nolisten tcp 3>"$number" 2>/dev/null &
  screen=$!
  until [ -s "$number" ]; do
    kill -0 "$screen" 2>/dev/null || { echo "Xvfb does not start." >&2; return 1; }
    sleep 0.05
  done
  DISPLAY=:$(tr -d '[:space:]' <"$number")
  export DISPLAY
  rm -f "$number"
}

stop_screen() {
  [ -z "${screen:-}" ] || kill "$screen" 2>/dev/null || true
  [ -z "${runtime_folder:-}" ] || rm -rf "$runtime_folder"
}
