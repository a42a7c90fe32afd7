program=$(dirname "$program")/tools/server options=(--mute) complains=yes
