#include "hollow"

// An object in the rock below a floor, as grey as the rock: slightly lighter than that where light falls on it, and almost invisible where it is
// dark.
uniform vec4 hollow; // the hollow around the object; in a built wall, the object's dark parts are black

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    if (found.a == 0.0) discard;
    vec3 seen = found.rgb / found.a;
    float light = clamp((seen.r - 0.1) / 0.85, 0.0, 1.0), glows = smoothstep(0.7, 0.4, seen.b / seen.r) * light; // embers keep their colour
    float foot = smoothstep(-0.8, mix(0.4, 1.5, hollow.w), above(hollow)); // above the mist the object hides the strokes of the rock
    float left = mix(max(0.8, hollow.w), 1.0, smoothstep(0.05, 0.3, light)) * found.a;
    vec3 stone = mix(ink * (1.0 - 0.5 * hollow.w), dulled(paper, 0.3), 0.1 * (1.0 - hollow.w) + 0.58 * light);
    if (hollow.w > 0.0) stone = mix(paper, stone, foot); // an opening in a wall is filled with mist, a hollow in natural rock isn't
    else left *= foot;
    colour = vec4(mix(stone, paper * seen / max(seen.r, 0.1), glows) * left, left);
}
