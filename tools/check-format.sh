#!/usr/bin/env bash
# Fails when a source file is not laid out as .clang-format says; --fix mends them.
set -euo pipefail
cd "$(dirname "$0")/.."
mapfile -t files < <(find localserver src tests tools walk -name '*.cpp' -o -name '*.h')
if [ "${1-}" = --fix ]; then
    clang-format-19 -i "${files[@]}"
else
    printf '%s\n' "${files[@]}" | xargs -P "$(nproc)" -n 40 clang-format-19 --dry-run --Werror 2>&1 | head -20
    [ "${PIPESTATUS[1]}" = 0 ] || { echo "Run tools/check-format.sh --fix"; exit 1; }
    echo "All sources are laid out well."
fi
