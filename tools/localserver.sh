# Sourced by ./play and the walk.

# start_server PRESET FOLDER CONFIG: starts the local game server on a free port. It ends with the script.
start_server() {
    local state=$2
    mkdir -p "$state"
    rm -f "$state/ready"
    # Ctrl-C or Ctrl-Z here must not stop the game of another who plays on it.
    MAHJONG_CONFIG=$3 setsid "build/$1/localserver/localserver" --state "$state" --port 0 >"$state/log" 2>&1 &
    export MAHJONG_SERVER_PID=$!
    trap 'kill $MAHJONG_SERVER_PID 2>/dev/null || true' EXIT
    until [ -s "$state/ready" ]; do
        kill -0 $MAHJONG_SERVER_PID 2>/dev/null || { cat "$state/log" >&2; echo "The local game server did not start." >&2; exit 1; }
        sleep 0.1
    done
}

# lead_to_server FOLDER CONFIG COPY: writes a copy of the configuration that leads a client to the server of that folder.
lead_to_server() {
    export MAHJONG_CA=$1/certificate.pem
    sed "s/localhost:8443/localhost:$(cat "$1/ready")/" "$2" >"$3"
}

# ended_early LOG: shows what went wrong.
ended_early() {
    grep -v ' ► ' "$1" | tail -5 >&2
    echo "It ended early; $1 says more." >&2
    exit 1
}
