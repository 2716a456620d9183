// Ink on the ground, never as black as a hole. The paper drinks it: grey creeps out round it, while all that was dark becomes as pale, the
// thinnest first.
void main() {
    const float border = 0.16; // as dense is a picture where its ink begins
    float deep = texture(picture, vec3(uv, page)).a, drunk = 1.0 - tint.a;
    float dry = border + (1.0 - border) * smoothstep(0.0, 0.75, drunk), edge = mix(border, 0.03, smoothstep(0.0, 0.25, drunk));
    float wet = clamp((deep - dry) / max(fwidth(deep), 0.004 + 0.5 * drunk) + 0.5, 0.0, 1.0);
    float rim = deep * (0.2 + noise(place * vec2(1.3, 3.5)) + 0.5 * noise(place * vec2(4.0, 11.0)));
    float grey = 0.28 * smoothstep(edge, edge + 0.06, rim) * smoothstep(1.0, 0.6, drunk);
    colour = vec4(ink, 1) * max(0.78 * wet, grey) * seen();
}
