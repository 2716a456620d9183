#include "ground"

// A cliff over which green has grown: old ivy hangs over the edge, as long threads of a dry brush.
float ivy(vec2 p) {
    float grown = smoothstep(0.4, 0.75, noise(vec2(p.x * 0.11 + seed, 8.0))), reach = grown * (2.5 + 3.0 * noise(vec2(p.x * 0.5, seed)));
    float sway = 0.5 * noise(vec2(p.y * 0.5, p.x * 0.15));
    return p.y > reach ? 0.0 : hairs(vec2(1.5 * p.y, 0.45 * (p.x + sway)), 1.1 - 0.9 * p.y / reach);
}

void main() {
    begin(torn);
    vec2 p = vec2(uv.x, depth);
    float green = ivy(p);
    if (green > 0.9) hides = 0.9;
    finish(green > 0.9 ? green : rock(p));
}
