# The program looks for its data beside itself.
mkdir Data
ln -s "$(dirname "$program")"/Data/* Data
rm Data/com.dat
ln "$program" brothwick
program=./brothwick
complains=yes
