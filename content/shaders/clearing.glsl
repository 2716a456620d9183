#include "hero"
// Where night gives way to bare paper, within the shape of a picture. Its tone hangs on the place alone: many of them lie over each other without
// a seam.

void main() {
    float shape = texture(picture, vec3(uv, page)).a * tint.a;
    if (shape < 0.04) discard;
    vec2 from = place - _HeroPlace.xy; // hairs of the brush run round her, and meet below the ground
    float hair = noise(vec2(atan(from.x, from.y) * 2.5 + 9.0, length(from) * 4.0));
    float torn = 0.08 * (cloud(place * 0.2) - 0.5) + 0.16 * (hair - 0.5);
    float border = shape > 0.4 ? 1.0 : smoothstep(0.17, 0.23, shape + torn);
    float wash = 0.7 * noise(place * vec2(0.09, 0.2)) + 0.3 * noise(place * vec2(0.3, 0.7));
    float cover = border * max(smoothstep(-0.1, 0.3, place.y - _HeroPlace.w), flies());
    colour = vec4(mix(vec3(0.82, 0.84, 0.77), vec3(0.95, 0.95, 0.89), wash) * cover, cover);
}
