#!/usr/bin/env bash
# lint-skins.sh QMLLINT MODULES SCRATCH SKIN...: lints skins, named from their room's folder.
#
# qmllint follows an id into a delegate only under `pragma ComponentBehavior: Bound`, but a Loader of Qt 6.4 can't
# make a bound component. So the skins go without the pragma, and copies that have it are linted.
set -euo pipefail
qmllint=$1 modules=$2 scratch=$3
shift 3
if grep -Hn '^pragma ComponentBehavior' "$@"; then
    echo "Error: leave this pragma out; a Loader would stay empty under it."
    exit 1
fi
rm -rf "$scratch"
mkdir -p "$scratch"
cp --parents "$@" "$scratch"
cd "$scratch"
sed -i '1s/^/pragma ComponentBehavior: Bound; /' "$@"
# Later versions let warnings pass unless they are told a number, and have another name for most of what the skins silence.
strict=()
if [[ $("$qmllint" --help) == *--max-warnings* ]]; then
    strict=(--max-warnings 0)
    sed -i -E 's/(qmllint (dis|en)able) type/\1 missing-property/' "$@"
fi
# Every skin imports its own module, needed or not: qmllint finds the room's other types through it.
exec "$qmllint" "${strict[@]}" --unused-imports disable -I "$modules" "$@"
