#!/usr/bin/env bash
# check-install.sh PRESET: installs the built client into an empty folder and starts it there, knowing nothing of the
# build, until it shows its login screen.
set -euo pipefail
cd "$(dirname "$0")/.."
home=$(mktemp -d)
trap 'kill $(jobs -p) 2>/dev/null || true; rm -rf "$home"' EXIT
cmake --install "build/$1" --prefix "$home/client" >/dev/null

Xvfb -displayfd 3 -screen 0 1136x640x24 -nolisten tcp 3>"$home/display" 2>/dev/null &
until [ -s "$home/display" ]; do
    kill -0 $!
    sleep 0.1
done
cd "$home/client"
touch "$home/log"
env -i DISPLAY=":$(cat "$home/display")" LANG=C.UTF-8 HOME="$home" XDG_RUNTIME_DIR="$home" \
    timeout 120 ./mahjong --device phone >"$home/log" 2>&1 &
until grep -q 'the screen .*[Ll]ogin.* is shown' "$home/log"; do
    kill -0 $! 2>/dev/null || { tail "$home/log" >&2; echo "The installed client shows no login screen." >&2; exit 1; }
    sleep 0.2
done
# Its pictures are read in the background.
sleep 3
kill -0 $!
if grep -E '^qrc:|failed: |\[ERROR\]' "$home/log" >&2; then
    echo "The installed client misses something." >&2
    exit 1
fi
echo "The installed client starts from its own folder: $(ls | xargs)."
