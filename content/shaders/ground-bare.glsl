#include "ground"

// Earth above natural rock. Objects in the rock are separate images.
void main() {
    begin(torn);
    finish();
}
