// A figure that was just hit: ink covers it, and runs off again as the alpha of fill falls. fill: colour and amount of the ink.
// Red parts stay red and pale ones such as the face stay visible, otherwise the figure would be a shapeless black blot. Nothing on it is darker than
// the ink.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    vec3 plain = found.rgb / max(found.a, 0.01);
    float run = 0.1 + 0.8 * (0.8 * noise(place * vec2(1.3, 0.7)) + 0.2 * noise(place * vec2(6.0, 2.0)));
    float inky = smoothstep(0.4, 0.2, plain.r - plain.g);
    float wet = smoothstep(-0.1, 0.1, fill.a - run) * (1.0 - smoothstep(0.6, 0.8, plain.r + 0.5 * fwidth(plain.r)));
    found.rgb = mix(found.rgb, mix(max(found.rgb, fill.rgb * found.a), fill.rgb * found.a, wet), inky);
    colour = found * tint * seen();
}
