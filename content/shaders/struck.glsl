// Whoever is struck: ink floods him, and as its colour loses strength it runs down off him. What is red on him stays so.
void main() {
    vec4 found = texture(picture, vec3(uv, page));
    vec3 plain = found.rgb / max(found.a, 0.01);
    float run = 0.1 + 0.8 * (0.7 * noise(place * vec2(6.5, 0.8)) + 0.3 * noise(place * vec2(17.0, 2.0)));
    float wet = smoothstep(-0.02, 0.02, fill.a - run) * smoothstep(0.4, 0.2, plain.r - plain.g);
    found.rgb = mix(found.rgb, fill.rgb * found.a, wet);
    colour = found * tint * seen();
}
