#include "fallen"

// The mask of whoever falls, as his ink draws it along: whole, only black and paper, and what is red on it. At last it runs dry hair by hair, as the
// stroke does.
uniform vec4 face;   // where its middle was on him, and where it is now
uniform float grown; // so many times as large it is in the end, or the stroke would swallow a small one

void main() {
    vec2 hangs = (place - face.zw) / mix(1.0, grown, smoothstep(0.05, 0.35, age));
    vec4 found = hisAt(face.xy + rotated(hangs, 0.8 * max(age - 0.3, 0.0) * sign(way.z)), 1.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    plain = mix(mix(ink, paper, clamp(1.35 * plain.g - 0.13, 0.0, 1.0)), plain, smoothstep(0.1, 0.25, plain.r - plain.g));
    vec2 drawn = alongBlow(hangs);
    float left = 1.0 - 1.4 * smoothstep(0.6, 0.95, age) - 0.5 * noise(vec2(0.8 * drawn.x, 20.0 * drawn.y) + own);
    colour = vec4(plain, 1) * found.a * smoothstep(0.1, 0.22, left);
    colour *= aboveGround() * seen();
}
