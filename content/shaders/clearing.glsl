#include "hero"
// Bare paper in the night of `hush`, in the shape of the texture, as left by a broad dry brush that went to and fro. Its tone depends only on the
// position, so that several of them can overlap without a seam.

void main() {
    float shape = texture(picture, vec3(uv, page)).a * tint.a;
    if (shape < 0.03) discard;
    vec2 on = rotated(place, 0.09);
    on.y += 1.6 * noise(on.x * 0.06, 3.0) + 0.25 * noise(on.x * 0.4, 5.0); // strokes by hand are never straight
    float pull = noise(on.y * 0.5, 11.0);
    float hair = 0.36 * noise(on * vec2(0.07, 2.6)) + 0.34 * noise(on * vec2(0.11, 8.0)) + 0.3 * noise(on * vec2(0.23, 19.0));
    float left = shape - 0.22 + 0.2 * (pull - 0.5) + 0.95 * (hair - 0.5) * smoothstep(0.95, 0.3, shape) - 0.3 * smoothstep(0.13, 0.03, shape);
    float border = clamp(left / max(fwidth(left), 0.02) + 0.5, 0.0, 1.0);
    float wash = noise(place * vec2(0.12, 0.27));
    float cover = border * max(smoothstep(-0.1, 0.3, place.y - _HeroPlace.w), flies());
    colour = vec4(mix(vec3(0.82, 0.84, 0.77), vec3(0.95, 0.95, 0.89), wash) * cover, cover);
}
