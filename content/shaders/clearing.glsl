// Where night gives way to bare paper, within the shape of a picture. Its tone hangs on the place alone: many of them lie over each other without
// a seam.
uniform vec4 _HeroPlace; // its last number is the height of the ground, or of the air close below her

void main() {
    float shape = texture(picture, vec3(uv, page)).a * tint.a;
    if (shape < 0.04) discard;
    float torn = 0.12 * (cloud(place * 0.3) - 0.5) + 0.05 * (noise(place * vec2(0.5, 5.0)) - 0.5);
    float border = shape > 0.36 ? 1.0 : smoothstep(0.15, 0.25, shape + torn);
    float wash = 0.7 * noise(place * vec2(0.09, 0.2)) + 0.3 * noise(place * vec2(0.3, 0.7));
    float cover = border * smoothstep(-0.1, 0.3, place.y - _HeroPlace.w);
    colour = vec4(mix(vec3(0.82, 0.84, 0.77), vec3(0.95, 0.95, 0.89), wash) * cover, cover);
}
