// The build links every layer to this alone, to see that it needs none above it.
int main() {}
