#include "ground"

void main() {
    begin(laid);
    finish(blocks(vec2(uv.x, depth)));
}
