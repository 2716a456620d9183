#include "heat"

void main() { heat(1.0, 4.0); }
