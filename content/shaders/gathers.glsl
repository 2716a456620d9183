#include "hero"

// The charge of the heavy wave: ink and light that rise out of a crack in the ground. First there are broad tongues, which then lean together until
// they look like a blade. The light in their middle is bare paper, and the earth that they break up is black.
uniform vec4 gathers = vec4(0, 0, 3, 1); // x, y: middle of the crack; z: half its width, in world units; w: how far it is charged, from 0 to 1
uniform float _UnscaleTime; // seconds, which also pass during pauses

// Returns 1 inside of an edge and 0 outside. The edge is one pixel wide.
float sharp(float inside) { return clamp(inside / max(fwidth(inside), 0.001) + 0.5, 0.0, 1.0); }

void main() {
    vec2 p = place - gathers.xy;
    float aside = abs(p.x) / gathers.z, share = gathers.w, up = p.y / mix(8.0, 14.0, share);
    if (up > 1.0 || p.y < -0.6) discard;
    float lean = gathers.z * mix(0.95, 0.6, share) * pow(1.0 - max(up, 0.0), mix(0.6, 1.6, share));
    // v: position across the tongues, from -1 to 1 between their edges.
    float v = (p.x + 0.5 * up * sin(0.5 * p.y - 3.0 * _UnscaleTime)) / max(lean, 0.01), run = p.y - 8.0 * _UnscaleTime;

    // Each bristle keeps its position between the edges, and ends at its own height. Near the tip the fine ones would be thinner than a pixel, so
    // they are left out there.
    float broadHair = noise(vec2(v * 8.0 + 20.0, run * 0.06)), fineHair = noise(vec2(v * 23.0 + 50.0, run * 0.13));
    fineHair = mix(fineHair, 0.5, smoothstep(0.2, 0.5, 23.0 * fwidth(v)));
    float tongue = mix(0.35, 1.0, noise(vec2(v * 3.0 + 9.0, 0.7 * _UnscaleTime))) + 0.3 * share;
    float left = 0.6 * broadHair + 0.4 * fineHair - 0.34 - 0.5 * max(up, 0.0) / tongue - 0.22 * abs(v) + 0.16 * share;
    float drawn = sharp(left) * sharp(1.0 - abs(v)) * smoothstep(0.05, 0.3, lean) * step(0.0, p.y);
    float light = sharp(0.3 + 0.5 * (broadHair - 0.4) - abs(v)), dark = sharp(fineHair + 0.15 * abs(v) - 0.3 * up - 0.63);
    float near = smoothstep(3.6, 2.0, fromHer()); // no black close to the hero
    vec3 tone = mix(mix(tint.rgb * (0.7 + 0.6 * fineHair), ink, dark * (1.0 - near)), vec3(0.97, 0.97, 0.91), light);

    // Clods of earth, the tallest in the middle.
    float clod = 0.2 + 1.2 * jagged(p.x * 0.8, 7.0) * abs(2.0 * fract(p.x * 0.9 + 0.6 * jagged(p.x * 1.3, 4.0)) - 1.0);
    float soil = step(aside, 1.0) * sharp(p.y + 0.25 * (1.0 - aside * aside)) * sharp((1.0 - aside) * (1.0 - 0.8 * near) * clod - p.y);
    colour = mix(vec4(tone, 1.0) * drawn, vec4(ink, 1.0), soil) * seen();
}
