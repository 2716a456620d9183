#include "heat"

void main() { heat(1.5); }
