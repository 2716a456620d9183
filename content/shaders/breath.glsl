// Pale mist along the ground, behind the characters. uv: x position in world units, and height from -1 (lower end) over 0 (surface of the ground) to
// 1 (upper end).
// strength: opacity from 0 to 1. left, right: x position of its ends in world units.
uniform float strength, left, right;
void main() {
    float ends = smoothstep(0.0, 7.0, min(place.x - left, right - place.x));
    float top = 0.55 + 0.45 * cloud(vec2(place.x * 0.08 + seed, place.y * 0.15));
    float amount = strength * ends * smoothstep(top, top * 0.2, uv.y) * smoothstep(-0.9, -0.1, uv.y);
    colour = vec4(paper * amount, amount);
}
