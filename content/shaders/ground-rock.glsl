#include "ground"

void main() {
    begin(torn);
    finish(rock(vec2(uv.x, depth)));
}
