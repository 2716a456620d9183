// Pale mist along the ground. uv: along, height -1..1 from the line.
uniform float strength, left, right;
void main() {
    float ends = smoothstep(0.0, 7.0, min(place.x - left, right - place.x));
    float top = 0.55 + 0.45 * cloud(vec2(place.x * 0.08 + seed, place.y * 0.15));
    float amount = strength * ends * smoothstep(top, top * 0.2, uv.y) * smoothstep(-0.9, -0.1, uv.y);
    colour = vec4(paper * amount, amount);
}
