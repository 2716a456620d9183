#include "upright"

// Rock that was left standing when a hall was dug out.
// uv: place from the middle of its foot, in units; tint: half width, length, its own seed, ink.

// Its borders: rock breaks in large pieces, and small ones.
float broken(float up, float own) { return jagged(up * 0.17, own) + 0.3 * jagged(up * 0.8, own + 1.0) - 0.65; }

void main() {
    pixel = fwidth(place.y);
    float own = tint.z, up = uv.y, part = up / tint.y, carries = smoothstep(0.45, 1.0, part);
    float broad = tint.x * (0.85 + 1.5 * carries * carries + 0.25 * smoothstep(0.4, 0.2, part));
    float left = uv.x + broad * (1.0 + 0.45 * broken(up, own)), right = broad * (1.0 + 0.45 * broken(up, own + 3.0)) - uv.x;
    float inside = min(left, right);
    if (inside <= 0.0) discard;
    float lit = 1.1 * uv.x / broad - 0.25;
    stand(part, inside, tint.w * hewn(uv, inside, own, lit));
}
