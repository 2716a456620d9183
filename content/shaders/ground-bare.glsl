#include "ground"

// Earth and rock without anything drawn on it: what lies in it are pictures.
void main() {
    begin(torn);
    finish();
}
