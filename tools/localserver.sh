# Sourced by ./play: starts the local game server and ends it with the script.
state=$PWD/build/localserver
mkdir -p "$state"
rm -f "$state/ready"
"build/$preset/localserver/localserver" --state "$state" >"$state/log" 2>&1 &
server=$!
trap 'kill $server 2>/dev/null || true' EXIT
export MAHJONG_CA=$state/certificate.pem MAHJONG_SERVER_PID=$server
for _ in $(seq 50); do
    [ -f "$state/ready" ] && break
    sleep 0.1
done
[ -f "$state/ready" ] || { cat "$state/log" >&2; die "The local game server did not start."; }
