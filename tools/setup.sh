# Sourced by ./play, ./test, .ci/run and tools/on-debian.sh: installs what is missing and makes the client's data.

cd "$(dirname "${BASH_SOURCE[0]}")/.." || exit 1
say() { printf '\033[1m%s\033[0m\n' "$*"; }
die() { printf '%s\n' "$*" >&2; exit 1; }

# Turns the output of ninja or apt into a bar on a terminal, and into a line for each tenth elsewhere.
show_progress() {
    local line percent last=0 began=$SECONDS bar
    while IFS= read -r line; do
        if [[ $line =~ ^\[([0-9]+)/([0-9]+)\] ]]; then
            [ "${BASH_REMATCH[2]}" -gt 10 ] || continue
            percent=$((100 * BASH_REMATCH[1] / BASH_REMATCH[2]))
        elif [[ $line =~ ^(dl|pm)status:.*:([0-9]+)\.[0-9]+: ]]; then
            percent=$((BASH_REMATCH[2] / 2))
            [ "${BASH_REMATCH[1]}" = dl ] || percent=$((percent + 50))
        else
            continue
        fi
        if [ -t 1 ]; then
            printf -v bar '%*s' $((percent * 2 / 5)) ''
            printf '\r  [%-40s] %3d %%  %d s' "${bar// /#}" $percent $((SECONDS - began))
        elif [ $((percent / 10)) -gt $((last / 10)) ]; then
            printf '  %3d %%  %d s\n' $percent $((SECONDS - began))
        fi
        last=$((percent > last ? percent : last))
    done
    [ ! -t 1 ] || printf '\r\033[K'
}

as_root() {
    if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi
}

# install_packages [MORE...]
install_packages() {
    if ! command -v dpkg-query >/dev/null; then
        say "What has to be installed, by Debian's names: all of packages.txt${*:+, and $*}."
        return
    fi
    # npm comes with other builds of Node.js than Debian's too, and the two don't go together.
    local wanted missing
    wanted="$(grep -v '^#' packages.txt) $*"
    command -v npm >/dev/null || wanted="$wanted nodejs npm"
    missing=$(for name in $wanted; do
        dpkg-query -W -f='${db:Status-Status}' "$name" 2>/dev/null | grep -q '^installed$' || printf '%s ' "$name"
    done)
    [ -z "$missing" ] && return
    say "Installing: $missing"
    [ "$(id -u)" = 0 ] || echo "This needs the administrator's rights, nothing else does."
    as_root apt-get update -qq
    as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq -o APT::Status-Fd=1 --no-install-recommends \
        $missing 2>&1 | tee build/apt.log | show_progress ||
        { tail -20 build/apt.log; die "The packages could not be installed."; }
}

# run_quietly LOG COMMAND...: shows how far it has come, and the end of the log when it fails.
run_quietly() {
    local log=$1
    shift
    "$@" 2>&1 | tee "$log" | show_progress ||
        { grep -E 'error|Error|FAILED|^Warning:' "$log" | head -40; tail -15 "$log"; die "Failed; all of it is in $log."; }
}

make_data() {
    say "Making pictures, sounds and texts"
    [ -f build/tools/build.ninja ] || run_quietly build/tools.log cmake -S tools -B build/tools -G Ninja \
        -DCMAKE_CXX_COMPILER=clang++ -DCMAKE_COMPILE_WARNING_AS_ERROR="${CI-}"
    run_quietly build/data.log cmake --build build/tools
}

# build PRESET TARGETS...
build() {
    local preset=$1
    shift
    say "Building the $preset client"
    [ "build/$preset/build.ninja" -nt CMakePresets.json ] ||
        run_quietly "build/configure-$preset.log" cmake --fresh --preset "$preset"
    run_quietly "build/build-$preset.log" cmake --build "build/$preset" ${*:+--target "$@"}
}

mkdir -p build
