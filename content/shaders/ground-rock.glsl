#include "ground"

float body(vec2 p) { return cliff(p); }

void main() {
    begin(torn);
    finish(cuts());
}
