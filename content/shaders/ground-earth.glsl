#include "ground"

// Earth that people live on. Where it breaks off there is rock in it.
void main() {
    begin(torn);
    float bare = smoothstep(3.6, 3.5, ends + 1.4 * (cloud(place * 0.5) - 0.5)) * step(0.1, depth);
    finish(bare > 0.0 ? mix(earth(depth), rock(), bare) : earth(depth));
}
