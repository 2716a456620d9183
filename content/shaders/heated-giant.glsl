#include "heat"

void main() { heat(1.5, 1.0); }
