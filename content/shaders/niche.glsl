#include "upright"

// The hollow behind a statue: one dark wash that pales towards the ground, and on it the shadow of the vault before it, drawn in one pull along
// its right side and over. That vault covers its borders. uv: place from the middle of its foot; tint: half its width, height, its own seed, ink.
void main() {
    pixel = fwidth(place.y);
    vec2 away = uv - vec2(-0.2 * tint.x, tint.y - 1.15 * tint.x); // from the middle of the light that comes in
    float up = uv.y / tint.y, turned = away.y < 0.0 ? 0.0 : atan(away.y, away.x), far = away.y < 0.0 ? away.x : length(away);
    float shadow = pull(vec2(min(away.y, 0.0) + turned * tint.x, far + tint.z), 0.6 + 0.9 * (far - 0.8 * tint.x) - 0.5 * turned * turned);
    stand(up, tint.x - abs(uv.x), tint.w * (0.35 + 0.6 * smoothstep(0.15, 0.8, up) + 0.45 * shadow));
}
