#include "ground"

void main() {
    begin(torn);
    float ink = earth(depth + tint.w * smoothstep(0.0, 2.5, depth));
    float bare = smoothstep(3.6, 1.2, ends + 1.4 * (cloud(place * 0.5) - 0.5)) * smoothstep(0.1, 1.4, depth); // where it breaks off
    finish(bare > 0.0 ? mix(ink, rock(depth), bare) : ink, 0.0);
}
