#!/usr/bin/env bash
# walk.sh PRESET WAY [DEVICE]: lets the built client walk by itself on a virtual screen and leaves pictures in
# build/walk/DEVICE/WAY. WAY is one of walk/ways, "table" for the table alone, or "all".
# WALK_LANGUAGE=es (fr, ja, ru, zh_CN, zh_TW) has it walked in that language, into build/walk/DEVICE/WAY-es.
set -euo pipefail
cd "$(dirname "$0")/.."
source tools/localserver.sh
preset=$1 way=$2 device=${3-}
ways=$("build/$preset/mahjong-walk" --list; echo "table default en phone tablet")

if [ -z "$device" ]; then
    [ "$way" != all ] || rm -rf build/walk
    # The software renderer keeps several cores busy for each window.
    awk -v way="$way" 'way == "all" || way == $1 { for (i = 4; i <= NF; i++) print $1, $i }' <<<"$ways" |
        xargs -L 1 -P "$((($(nproc) + 2) / 3))" tools/walk.sh "$preset"
    tools/gallery.sh build/walk
    echo "The pictures are in $PWD/build/walk; index.html there shows them all"
    exit
fi

config=$(awk -v way="$way" 'way == $1 { print $2 }' <<<"$ways")
[ -n "$config" ] || { echo "There is no way '$way': see walk/ways." >&2; exit 1; }
language=${WALK_LANGUAGE:-$(awk -v way="$way" 'way == $1 { print $3 }' <<<"$ways")}
declare -A language_ids=([en]=10 [zh_TW]=20 [zh_CN]=30 [es]=40 [fr]=50 [ru]=70 [ja]=80)
language_id=${language_ids[$language]:?is no language of the client}
run=$way${WALK_LANGUAGE:+-$language}
case $device in
phone) screen=1136x640 metrics=phone ;;
tablet) screen=2048x1536 metrics=tablet ;;
long) screen=2400x1080 metrics=2400x1080@420+90 ;;
*) screen=${device%@*} metrics=$device ;;
esac
# Phones draw with OpenGL ES; the tablet's walks show the desktop's OpenGL.
[ "$device" = tablet ] || export QT_XCB_GL_INTEGRATION=xcb_egl

# A walk begins as a new player does, and leaves the real one's settings and server alone.
pictures=$PWD/build/walk/$device/$run
home=$PWD/build/walk/state/$device-$run
rm -rf "$pictures" "$home"
mkdir -p "$pictures" "$home"
chmod 700 "$home"
export XDG_RUNTIME_DIR=$home XDG_DATA_HOME=$home XDG_CONFIG_HOME=$home MAHJONG_DATA=$PWD/build/data
# The log also names the driver.
export QT_LOGGING_RULES="${QT_LOGGING_RULES-*.debug=false};qt.rhi.general.debug=true"
program=(mahjong-table)
if [ "$way" != table ]; then
    program=(mahjong-walk --config "$home/config.xml" "$way")
    [ "$config" = default ] && file=fconfig-default.xml || file=config/$config.xml
    start_server "$preset" "$home/server" "$MAHJONG_DATA/$file"
    lead_to_server "$home/server" "$MAHJONG_DATA/$file" "$home/config.xml"
    # An edition without English speaks its first language, before the login and to every new player.
    others='|30|40|50|70|80'
    [ "$language" = en ] ||
        sed -i -E "s/<LangTypes>[^<]*/<LangTypes>$language_id${others/|$language_id/}/" "$home/config.xml"
fi

# The X server picks a free display itself; xvfb-run's guess collides when two walks start at once.
Xvfb -displayfd 3 -screen 0 "${screen}x24" -nolisten tcp 3>"$home/display" 2>/dev/null &
xserver=$!
trap 'kill $xserver ${MAHJONG_SERVER_PID-} 2>/dev/null || true' EXIT
until [ -s "$home/display" ]; do
    kill -0 $xserver
    sleep 0.1
done
status=0
DISPLAY=:$(cat "$home/display") timeout "${WALK_SECONDS:-900}" "build/$preset/${program[0]}" --device "$metrics" --pictures "$pictures" \
    "${program[@]:1}" 2>"$home/client.log" >/dev/null || status=$?
# A way runs against the real clock and a server that shuffles. One that missed a step says so and is walked once
# more; a crash, a hang or a skin's warning gets no second try.
if [ $status = 1 ] && [ -z "${SECOND_TRY-}" ] && ! grep -q '^qrc:' "$home/client.log"; then
    echo "  $way, $device is walked again: $(grep -v ' ► ' "$home/client.log" | tail -1)" >&2
    kill $xserver ${MAHJONG_SERVER_PID-} 2>/dev/null || true
    SECOND_TRY=1 exec tools/walk.sh "$preset" "$way" "$device"
fi
[ $status = 0 ] || ended_early "$home/client.log"
if [ "$device" != tablet ] && ! grep -q 'VERSION: OpenGL ES' "$home/client.log"; then
    echo "The way '$way' wasn't drawn with OpenGL ES." >&2
    exit 1
fi
if grep '^qrc:' "$home/client.log" >&2; then
    echo "A skin has warned on the way '$way'." >&2
    exit 1
fi
# Each blemish once, with the first picture that shows it.
sed -n "s/^Blemish:/  $run, $device:/p" "$home/client.log" | awk -F' [(]in ' '!known[$1]++'
echo "  $run, $device: $(ls "$pictures" | wc -l) pictures"
