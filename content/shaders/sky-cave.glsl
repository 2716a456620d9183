#include "cavern"
#include "daylight"

// The back wall of a cave instead of a sky. Daylight falls in through a hole in the roof, where other skies have their sun.
void main() {
    vec2 p = place - disc.xy;
    float falls = disc.w * bare(p.x + 0.3 * p.y, p.y, disc.z * (1.0 + 0.04 * max(10.0 - p.y, 0.0)), seed);
    float strong = mix(0.35 * smoothstep(-20.0, -6.0, p.y), 1.0, smoothstep(-5.0, 6.0, p.y));
    colour = vec4(mix(mix(paper, above, wall(0.0) * (1.0 - falls)), discTone, falls * strong), 1.0);
}
