program=$(dirname "$program")/tools/server options=(--lang en)
