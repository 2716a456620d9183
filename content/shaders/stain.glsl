// Ink on the floor, which is seen aslant: a flat pool, dark and wet in its middle, with a pale border that creeps on along the fibres. The dark grows
// smaller until only the pale is left. The picture says how far inside a pool this place is.
void main() {
    float drunk = 1.0 - tint.a, hairs = 0.6 * noise(vec2(0.45 * place.x, 13.0 * place.y)) + 0.4 * noise(vec2(1.3 * place.x, 27.0 * place.y));
    float inside = 2.0 * texture(picture, vec3(uv, page)).a - 1.0 + 0.5 * (sway(place * vec2(0.9, 4.0)) - 0.5) + 0.5 * (hairs - 0.5);
    float pale = 0.3 * smoothstep(-0.5, -0.05, inside) * smoothstep(1.0, 0.5, drunk), wet = smoothstep(0.0, 0.07, inside - 0.05 - 1.2 * drunk);
    colour = vec4(ink, 1) * max(pale, (0.8 + 0.15 * hairs) * wet) * seen();
}
