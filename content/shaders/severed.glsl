#include "fallen"

// The mask of whoever falls, as his ink draws it along: only black and paper, and what is red on it. Of the ink round it a rim stays, as broad as it
// likes. It cracks where the blow went through, and drains down the paper.
uniform vec4 face;   // where its middle was on him, and where it is now
uniform float grown; // so many times as large it is in the end, or the stroke would swallow a small one

vec4 maskAt(vec2 p) { return hisAt(p, 1.0); }
float isPale(vec2 p) { return smoothstep(0.7, 0.8, maskAt(p).g); }

void main() {
    vec2 hangs = (place - face.zw) / mix(1.0, grown, smoothstep(0.05, 0.35, age));
    vec2 from = rotated(hangs, 1.6 * max(age - 0.3, 0.0) * sign(way.z));
    float crack = from.y + 0.6 * from.x + 0.2 * size * (noise(5.0 * from.x / size, own) - 0.5);
    float parted = 0.1 * size * smoothstep(0.4, 0.7, age), rim = size * (0.08 + 0.3 * noise(2.5 * from / size));
    vec2 there = face.xy + from - sign(crack) * parted * vec2(0.5, 0.86);
    vec4 found = maskAt(there);
    float kept = smoothstep(0.2, 0.05, age) + isPale(there);
    for (int i = 0; i < 8 && kept < 0.6; i++) kept += isPale(there + rotated(vec2(rim, 0), 0.785 * float(i)));
    vec3 plain = found.rgb / max(found.a, 0.01);
    plain = mix(mix(ink, paper, clamp(1.35 * plain.g - 0.13, 0.0, 1.0)), plain, smoothstep(0.1, 0.25, plain.r - plain.g));
    float left = 0.6 * noise(9.0 * hangs.x / size, own) - 0.5 * hangs.y / size + 0.9 - 2.6 * smoothstep(0.7, 1.0, age);
    colour = vec4(plain, 1) * sharp(min(min(found.a - 0.5, left), abs(crack) - parted)) * smoothstep(0.4, 0.6, kept);
    colour *= aboveGround() * seen();
}
