#include "wash"
// What is left of a flood when it has come everywhere.
void main() { colour = vec4(wash(), 1.0); }
