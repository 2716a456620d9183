#include "ground"

// Earth that people live on. Where it breaks off there is rock in it.
void main() {
    begin(torn);
    float bare = smoothstep(3.6, 3.5, ends + 1.4 * (cloud(place * 0.5) - 0.5)) * step(0.1, depth);
    float soil = withOldRoot(earth(depth), vec2(uv.x, depth));
    finish(bare > 0.0 ? mix(soil, rock(), bare) : soil);
}
