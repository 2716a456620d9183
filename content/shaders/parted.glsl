// A picture that lets the paper through round her: light of her own never covers her.
uniform vec4 _HeroPlace = vec4(1e9, 1e9, -1e9, 0);

void main() {
    float clear = smoothstep(1.9, 2.5, length((place - _HeroPlace.xy) * vec2(1.0, 0.85)) + 0.5 * (noise(place * 1.7) - 0.5));
    colour = texture(picture, vec3(uv, page)) * tint * clear * seen();
}
