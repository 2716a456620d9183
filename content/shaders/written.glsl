// Text that is being written from top to bottom. Its ink is darker while it is wet.
uniform float _TitleTime = 1.0; // how much is written, from 0 to 1
uniform vec2 rows; // lower and upper edge of the text in world units
uniform float _Crack; // how much of the text has been struck off, from 0 to 1
uniform float _FillPhase; // white flash, from 0 to 1

void main() {
    vec4 found = texture(picture, vec3(uv, page));
    float down = (rows.y - place.y) / max(rows.y - rows.x, 0.001);
    float since = _TitleTime * 1.3 - down - 0.22 * cloud(place * 2.5);
    float wet = 1.0 - smoothstep(0.0, 0.3, since);
    float there = smoothstep(0.0, 0.05 + 0.1 * noise(place * 9.0), since);
    if (_Crack > 0.0) there *= smoothstep(0.0, 0.1, noise(place * 3.0) - 0.7 * _Crack);
    colour = mix(found * tint * mix(1.0, 0.8, wet * there), vec4(found.a), _FillPhase) * there * seen();
}
