# With the developers' tools the game tells of each request.
program=$(dirname "$program")/tools/server options+=(--debug) complains=yes
