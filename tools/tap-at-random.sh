#!/usr/bin/env bash
# tap-at-random.sh PRESET: the built client is tapped at random in real windows, both editions side by side, for ten
# minutes (MAHJONG_MINUTES), or up to twice as long until every screen has been seen.
set -euo pipefail
cd "$(dirname "$0")/.."
# A failure gets no second try, the log tells every tap, and the graphics driver's own leaks are not ours.
export SECOND_TRY=never QT_LOGGING_RULES= ASAN_OPTIONS=detect_leaks=0 WALK_SECONDS=$((150 * ${MAHJONG_MINUTES:-10} + 120))
failed=0
printf '%s\n' "random phone" "random-home 1024x768@132" | xargs -L 1 -P 2 tools/walk.sh "$1" || failed=1
sed -n 's/^soak: //p' build/walk/state/*-random*/client.log
exit $failed
