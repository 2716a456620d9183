#include "ground"

// Earth that people live on, and the roots of trees that stood here before them.
void main() {
    begin(torn);
    finish(oldRoot(vec2(uv.x, depth)));
}
