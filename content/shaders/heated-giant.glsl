#include "heat"

// A part of a giant that is about to attack.
void main() { heat(1.5, 1.0); }
