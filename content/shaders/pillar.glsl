#include "upright"

// Rock that was left standing when a hall was dug out: a dark face, a light one, and the ridge between them from the roof to the ground.
// uv: place from the middle of its foot, in units; tint: half width, length, its own seed, ink.

// Its borders and its ridge: rock breaks in large pieces, and small ones.
float broken(float up, float own) { return jagged(up * 0.17, own) + 0.3 * jagged(up * 0.8, own + 1.0) - 0.65; }

void main() {
    pixel = fwidth(place.y);
    float own = tint.z, up = uv.y, part = up / tint.y, carries = smoothstep(0.45, 1.0, part);
    float broad = tint.x * (0.85 + 1.5 * carries * carries + 0.25 * smoothstep(0.4, 0.2, part));
    float left = uv.x + broad * (1.0 + 0.45 * broken(up, own)), right = broad * (1.0 + 0.45 * broken(up, own + 3.0)) - uv.x;
    float inside = min(left, right);
    if (inside <= 0.0) discard;
    float ridge = uv.x + broad * (0.1 + 0.7 * broken(up, own + 6.0)); // to the right of it is light
    float press = noise(vec2(up * 0.2, own));
    vec2 p = vec2(up, uv.x + 0.12 * up);
    float density = pull(p, ridge < 0.0 ? 1.1 + (0.1 + 0.35 * press) * ridge : 0.3 + 0.5 * press - 0.8 * ridge);
    density = ridge < 0.0 ? 0.5 + 0.9 * density + 0.25 * pull(p + 9.0, 0.5) : 1.3 * density;
    float line = pressedLine(inside, left < right ? 0.1 + 0.2 * press : 0.12 + 0.25 * press);
    stand(part, inside, tint.w * (density + 1.5 * line));
}
