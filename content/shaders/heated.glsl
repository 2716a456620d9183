#include "heat"

// A part of a figure that is about to attack.
void main() { heat(1.0, 4.0); }
