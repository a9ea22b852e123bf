#!/usr/bin/env bash
# tapes.sh PRESET FOLDER: plays every .tape of the folder with the built client, each in a process of its own.
# SEED=N cuts the streams into polls as an earlier run did.
set -euo pipefail
root=$(cd "$(dirname "$0")/.." && pwd)
export player=$root/build/$1/mahjong-tape seed=${SEED:-$RANDOM}
export MAHJONG_DATA=$root/build/data QT_QPA_PLATFORM=offscreen
all=$(find "$2" -name '*.tape' | wc -l)
[ "$all" -gt 0 ] || { echo "There are no tapes in $2." >&2; exit 1; }
echo "Playing $all tapes with SEED=$seed"

play_one() {
    local output status=0
    output=$(timeout 600 "$player" "$seed" "$1" 2>&1) || status=$?
    [ $status != 0 ] || { echo passed; return; }
    [ $status = 1 ] || output+=$'\n'"$1: the client ended with status $status"
    printf '%s\n' "$output" >&2
}
export -f play_one
passed=$(find "$2" -name '*.tape' -print0 | sort -z |
    xargs -0 -n 1 -P "$(nproc)" bash -c 'play_one "$1"' _ | wc -l)
echo "$passed passed, $((all - passed)) failed"
[ "$passed" = "$all" ]
