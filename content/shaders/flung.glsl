// Whoever falls. Her blade went right through him: his halves slip off each other, with bare paper between them, and run down into one pool, his mask
// last. What the blow drove out of him flies on along the cut, in five heavy drops.
uniform vec4 way;    // his middle, and which way the blow went
uniform vec4 shown;  // what his picture shows
uniform float size, own;
uniform float ground = -1e9;
uniform float age;   // from 0 to 1

const vec3 jade = vec3(0.1, 0.47, 0.42);
const float heavy[5] = float[](0.15, 0.27, 0.12, 0.2, 0.1);

vec2 alongBlow(vec2 p) { return vec2(dot(p, way.zw), dot(p, vec2(-way.w, way.z))) / size; }

float sharp(float inside) { return clamp(inside / max(fwidth(inside), 0.01) + 0.5, 0.0, 1.0); }

// His body is on the first page, and his mask on the next one.
vec4 hisAt(vec2 p, float leaf) {
    vec2 at = vec2(0, 1) + (p - shown.xy) * vec2(1, -1) / shown.zw;
    return clamp(at, 0.0, 1.0) == at ? textureLod(picture, vec3(at, page + leaf), 0.0) : vec4(0);
}

// Her blade itself, drawn out to a point on both sides.
float blade(vec2 p) {
    float to = (p.x + 3.4) / 8.4, wide = 0.3 * to * max(1.0 - to, 0.0) * smoothstep(0.2, 0.08, age);
    return sharp(wide - abs(p.y)) * step(0.02, wide);
}

// Where on him that was which is here now, if it belongs to the half on this side of the cut.
vec2 cameFrom(vec2 at, float side) {
    float apart = 1.0 - pow(1.0 - smoothstep(0.03, 0.35, age), 2.0);
    vec2 across = vec2(-way.w, way.z) * side, ahead = way.zw * (across.y > 0.0 ? 0.75 : -0.1);
    return way.xy + rotated(at - way.xy - size * apart * (ahead + 0.22 * across), 0.14 * apart * side * sign(way.z + 0.01));
}

// Ink runs down in a few broad tongues, and spreads where it comes to the ground.
vec2 ranDown(vec2 at, float wet) {
    float tongue = noise(1.7 * at.x / size, own), high = max(at.y - ground, 0.0) / size, low = clamp(way.y - at.y, 0.0, 2.0 * size);
    at.x = mix(at.x, way.x, 0.45 * wet * exp(-2.5 * high));
    return at + vec2(0, wet * wet * (shown.w + 1.5 * size * tongue) + low * (1.0 - 1.0 / (1.0 + 1.5 * wet * tongue * tongue)));
}

vec4 halfOfHim(vec2 at, float side) {
    vec2 wet = cameFrom(ranDown(at, smoothstep(0.25, 1.0, age)), side);
    float sunk = smoothstep(0.36, 1.0, age);
    vec2 whole = cameFrom(at + vec2(0, 1.25 * shown.w * sunk * sunk), side);
    float hair = noise(vec2(4.0 * at.x, 0.7 * at.y) / size + own), left = hair + 0.1 - 1.2 * smoothstep(0.78, 1.0, age);
    vec4 mask = hisAt(whole, 1.0);
    vec3 plain = mask.rgb / max(mask.a, 0.01);
    plain = mix(mix(ink, paper, clamp(1.35 * plain.g - 0.13, 0.0, 1.0)), plain, smoothstep(0.1, 0.25, plain.r - plain.g));
    float body = sharp(min(min(hisAt(wet, 0.0).a - 0.5, side * alongBlow(wet - way.xy).y), left));
    return mix(vec4(ink, 1) * body, vec4(plain, 1), sharp(min(mask.a - 0.5, side * alongBlow(whole - way.xy).y)));
}

// Out of the cut, to where the blow went: a fan of dry hairs, and five drops ahead of it. Each is heavy in front, drawn out behind.
float flungOn(vec2 at) {
    float gone = smoothstep(0.02, 0.5, age), far = 1.0 - (1.0 - gone) * (1.0 - gone);
    vec2 from = alongBlow(at - way.xy + vec2(0, 5.0 * size * gone * gone * age));
    float past = from.x - 0.7, turn = from.y / (0.35 + 0.3 * max(past, 0.0)), hair = 0.6 * noise(5.0 * turn, own) + 0.4 * noise(13.0 * turn, own);
    float most = min(min(hair - 0.3 - 0.15 * past / (0.3 + far) - 1.5 * smoothstep(0.2, 0.6, age), 1.0 - abs(turn)), past);
    for (int i = 0; i < 5; i++) {
        float other = hash(vec2(own, i + 9)), fat = heavy[i] * smoothstep(0.9, 0.5, age);
        vec2 p = (from - vec2(1.0 + far * (2.0 + 1.1 * float(i)), (other - 0.5) * (0.5 + 0.25 * float(i)))) / fat;
        float torn = 0.85 + 0.3 * noise(0.7 * p.x, own + float(i) + 3.0 * sign(p.y)), back = max(1.0 + p.x / (5.0 + 4.0 * other), 0.0);
        most = max(most, fat * (torn * (p.x > 0.0 ? sqrt(max(1.0 - 0.3 * p.x * p.x, 0.0)) : back * back) - abs(p.y)));
    }
    return sharp(most) * step(0.005, most);
}

void main() {
    vec4 upper = halfOfHim(place, 1.0), lower = halfOfHim(place, -1.0);
    colour = upper + lower * (1.0 - upper.a);
    colour += vec4(ink, 1) * flungOn(place) * (1.0 - colour.a);
    colour = mix(colour, vec4(jade, 1), blade(alongBlow(place - way.xy)));
    colour *= sharp(place.y - ground + 0.1 + 0.2 * noise(1.3 * place.x, own)) * seen();
}
