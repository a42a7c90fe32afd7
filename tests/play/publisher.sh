program=$(dirname "$program")/tools/server
