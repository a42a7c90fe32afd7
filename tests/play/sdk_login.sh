program=$(dirname "$program")/tools/server
options+=(--set sdk=script)
