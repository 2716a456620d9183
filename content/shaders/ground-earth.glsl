#include "ground"

// Earth that people live on: a quiet wash, and here and there a block that the plough has always gone round.
void main() {
    begin(torn);
    float down = depth + 0.5 * (tint.z + tint.w) * smoothstep(0.0, 2.5, depth);
    float ink = withBlocks(earth(down) + 0.45 * exp(-1.3 * down) * clumps(15.0) * hairs(), down);
    float bare = smoothstep(3.6, 1.2, ends + 1.4 * (cloud(place * 0.5) - 0.5)) * smoothstep(0.1, 1.4, depth); // where it breaks off
    finish(bare > 0.0 ? mix(ink, rock(depth), bare) : ink, 0.0);
}
