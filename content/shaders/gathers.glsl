#include "hero"

// Ink and light that are called out of the earth: tongues well up along a crack, lean together, and are a blade in the end. The light is bare paper
// in their midst, and the soil that they tear up is black.
uniform vec4 gathers = vec4(0, 0, 3, 1); // the middle of the crack, half its length, and from 0 to 1 how much has come
uniform float _UnscaleTime;

float sharp(float inside) { return clamp(inside / max(fwidth(inside), 0.001) + 0.5, 0.0, 1.0); }

void main() {
    vec2 p = place - gathers.xy;
    float aside = abs(p.x) / gathers.z, share = gathers.w, up = p.y / mix(8.0, 14.0, share);
    if (up > 1.0 || p.y < -0.6) discard;
    float lean = gathers.z * mix(0.95, 0.6, share) * pow(1.0 - max(up, 0.0), mix(0.6, 1.6, share));
    float v = (p.x + 0.5 * up * sin(0.5 * p.y - 3.0 * _UnscaleTime)) / max(lean, 0.01), run = p.y - 8.0 * _UnscaleTime; // -1 and 1 are its borders

    // Each hair of the brush keeps its place between them, and ends at a height of its own. At the point they would be finer than the screen.
    float broadHair = noise(vec2(v * 8.0 + 20.0, run * 0.06)), fineHair = noise(vec2(v * 23.0 + 50.0, run * 0.13));
    fineHair = mix(fineHair, 0.5, smoothstep(0.2, 0.5, 23.0 * fwidth(v)));
    float tongue = mix(0.35, 1.0, noise(vec2(v * 3.0 + 9.0, 0.7 * _UnscaleTime))) + 0.3 * share;
    float left = 0.6 * broadHair + 0.4 * fineHair - 0.34 - 0.5 * max(up, 0.0) / tongue - 0.22 * abs(v) + 0.16 * share;
    float drawn = sharp(left) * sharp(1.0 - abs(v)) * smoothstep(0.05, 0.3, lean) * step(0.0, p.y);
    float light = sharp(0.3 + 0.5 * (broadHair - 0.4) - abs(v)), dark = sharp(fineHair + 0.15 * abs(v) - 0.3 * up - 0.63);
    float near = smoothstep(3.6, 2.0, fromHer()); // round her nothing is black
    vec3 tone = mix(mix(tint.rgb * (0.7 + 0.6 * fineHair), ink, dark * (1.0 - near)), vec3(0.97, 0.97, 0.91), light);

    // Earth breaks in clods, the tallest in the middle.
    float clod = 0.2 + 1.2 * jagged(p.x * 0.8, 7.0) * abs(2.0 * fract(p.x * 0.9 + 0.6 * jagged(p.x * 1.3, 4.0)) - 1.0);
    float soil = step(aside, 1.0) * sharp(p.y + 0.25 * (1.0 - aside * aside)) * sharp((1.0 - aside) * (1.0 - 0.8 * near) * clod - p.y);
    colour = mix(vec4(tone, 1.0) * drawn, vec4(ink, 1.0), soil) * seen();
}
