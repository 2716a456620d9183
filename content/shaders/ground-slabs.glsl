#include "ground"

// A floor of stone slabs. Objects in the rock below it are separate images.
void main() {
    begin(laid);
    finish();
}
