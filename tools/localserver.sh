# Sourced by ./play and the walk.

# start_server PRESET FOLDER OPTIONS...: starts the local game server, which ends with the script.
start_server() {
    local state=$2
    mkdir -p "$state"
    rm -f "$state/ready"
    "build/$1/localserver/localserver" --state "$state" "${@:3}" >"$state/log" 2>&1 &
    export MAHJONG_CA=$state/certificate.pem MAHJONG_SERVER_PID=$!
    trap 'kill $MAHJONG_SERVER_PID 2>/dev/null || true' EXIT
    until [ -s "$state/ready" ]; do
        kill -0 $MAHJONG_SERVER_PID 2>/dev/null || { cat "$state/log" >&2; echo "The local game server did not start." >&2; exit 1; }
        sleep 0.1
    done
}

# ended_early LOG: shows what went wrong.
ended_early() {
    grep -v ' ► ' "$1" | tail -5 >&2
    echo "It ended early; $1 says more." >&2
    exit 1
}
