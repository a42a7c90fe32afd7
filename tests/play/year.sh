# The diary is in English.
options+=(--lang en)
