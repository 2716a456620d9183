// A gash on a giant, over the part that it lies on: bare paper, with lips of ink where he is pale. The deepest are three cuts, and run down.
// tint: where its middle is, and half its length. fill: its way, how far it is open, what makes it unlike others, how far it has run.

// One pull of a blade, pressed down soon and drawn out to a point. Both borders are torn, and below it frays.
vec2 cut(vec2 p, float reach, float own, float pixel) {
    p.x /= reach;
    p.y += 0.05 * (noise(vec2(3.0 * p.x, 80.0 * own)) - 0.5);
    float to = 0.5 + 0.5 * p.x, wide = 0.5 * fill.y * reach * pow(max(to, 0.0), 0.9) * pow(max(1.0 - to, 0.0), 1.6);
    wide *= 0.5 + noise(vec2(9.0 * p.x + 60.0 * own, 5.0 * sign(p.y)));
    float across = -p.y / max(wide, 0.001), hair = noise(vec2(1.6 * p.x + 90.0 * own, 3.0 * across));
    float dry = 1.1 - smoothstep(-0.6, 1.0, across) * (0.3 + 0.9 * to) - 0.75 * hair, inside = (wide - abs(p.y)) / pixel + 0.5;
    return clamp(vec2(inside, inside + 0.04 / pixel), 0.0, 1.0) * vec2(clamp(dry / max(fwidth(dry), 0.02) + 0.5, 0.0, 1.0), 1) * step(abs(p.x), 1.0);
}

void main() {
    float size = tint.z, own = fill.z;
    vec2 from = (place - tint.xy) / size, way = vec2(cos(6.2832 * fill.x), sin(6.2832 * fill.x));
    vec2 p = vec2(dot(from, way), dot(from, vec2(-way.y, way.x)));
    float pixel = fwidth(place.x) / size;
    p.y += 0.12 * p.x * p.x;

    vec2 open = cut(p, 1.0, own, pixel);
    float run = 0.0;
    if (fill.w > 0.0) {
        open = max(open, max(cut(p - vec2(0.24, 0.24), 0.62, own + 0.3, pixel), cut(p - vec2(-0.2, -0.25), 0.7, own + 0.6, pixel)));
        for (int i = 0; i < 4; i++) { // out of the cuts, and straight down, whichever way they go
            float other = hash(vec2(i + 4, 50.0 * own)), along = 0.3 * float(i) - 0.5 + 0.1 * other;
            float aside = (i % 2 == 0 ? 0.0 : -0.25) - 0.12 * along * along;
            vec2 begin = way * along + vec2(-way.y, way.x) * aside;
            float down = (begin.y - from.y) / (fill.w * (0.5 + 1.2 * other * other));
            float thick = 0.018 + 0.05 * smoothstep(0.3, 0.0, down) + 0.02 * smoothstep(0.7, 0.95, down) * smoothstep(1.0, 0.97, down);
            run = max(run, clamp((thick - abs(from.x - begin.x + 0.02 * sin(7.0 * down))) / pixel + 0.5, 0.0, 1.0) * step(0.0, down) * step(down, 1.0));
        }
    }

    vec4 found = texture(picture, vec3(uv, page)), around = textureLod(picture, vec3(uv, page), 5.0);
    float pale = smoothstep(0.25, 0.35, around.g / max(around.a, 0.01));
    colour = vec4(ink, 1) * max(open.y, run) * pale;
    colour = mix(colour, vec4(paper, 1), max(open.x, run * (1.0 - pale))) * found.a * seen();
}
