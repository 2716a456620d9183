#include "ground"

// A floor of slabs without anything drawn below it: what lies there are pictures.
void main() {
    begin(laid);
    finish();
}
