// Spreads light along one direction: two passes, across and up, spread it evenly.
uniform vec2 reach; // one pixel
void main() {
    vec3 sum = texture(picture, vec3(uv, 0)).rgb * 0.2;
    for (int i = 0; i < 2; i++) {
        float away = 1.41 + 2.0 * float(i), part = i == 0 ? 0.304 : 0.096;
        sum += (texture(picture, vec3(uv + reach * away, 0)).rgb + texture(picture, vec3(uv - reach * away, 0)).rgb) * part;
    }
    colour = vec4(sum, 1);
}
