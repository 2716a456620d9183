// Rock breaks into blocks with flat faces. Each face gets one of three washes, and cuts with the side of a brush that follow it.

float pixel; // in units

// No edge of it is straight: so far a place is moved before its block is asked for.
vec2 broken(vec2 p, float own) {
    return vec2(0.8 * jagged(p.y * 0.45, own) + 0.3 * jagged(p.y * 1.9, own + 2.0),
        0.7 * jagged(p.x * 0.45, own + 3.0) + 0.3 * jagged(p.x * 1.9, own + 4.0));
}

// The face that is seen at a place: where it looks (to the right, up, to us) and where the next one does, how far inside its own border and
// inside that of the block this is, and its own number.
struct Face { vec3 looks, beside; float inside, within, own; };

// p: from the middle of the block; size: from there to its sides. What hangs is open above.
Face faceOf(vec2 p, vec2 size, float own, bool hangs) {
    vec3 first = vec3(0.0), second = vec3(0.0); // the slopes of the two lowest planes, and their numbers
    float low = 1e9, next = 1e9, within = 1e9, sides = hangs ? 5.0 : 6.0;
    for (float i = 0.0; i < sides + 2.0; i++) { // the last two are its front
        float chance = hash(vec2(i, own)), other = fract(chance * 17.3), steep, far;
        float turn = i < sides ? 3.24 + (i + 0.8 * (chance - 0.5)) * (hangs ? 0.71 : 1.047) : 3.14 * (i + 0.6 * chance);
        vec2 way = vec2(cos(turn), sin(turn));
        if (i < sides) {
            steep = 1.1 + 1.6 * other;
            far = length(way * size) * (0.8 + 0.3 * chance);
            within = min(within, far - dot(way, p));
        } else {
            steep = 0.1 + 0.35 * other;
            far = size.x * (0.5 + 0.5 * other) / steep;
        }
        float high = steep * (far - dot(way, p));
        vec3 plane = vec3(steep * way, chance);
        if (high < low) next = low, second = first, low = high, first = plane;
        else if (high < next) next = high, second = plane;
    }
    float inside = (next - low) / max(length(first.xy - second.xy), 0.05);
    return Face(normalize(vec3(first.xy, 1.0)), normalize(vec3(second.xy, 1.0)), inside, within, first.z);
}

// Hairs of a brush that is drawn that way, from 0 to 1.
float combed(vec2 p, vec2 way) {
    vec2 q = vec2(p.x * way.y - p.y * way.x, dot(p, way));
    return 0.45 * noise(q * vec2(1.9, 0.22)) + 0.3 * noise(q * vec2(6.0, 0.45) + 9.0) + 0.25 * noise(q * vec2(15.0, 0.9));
}

float pressedLine(float away, float thick) { return smoothstep(thick, thick - 0.05, away) * step(0.04, thick); }

// Down a slope of rock.
vec2 fall(Face face) { return normalize(vec2(0.9 * face.looks.x + 0.5 * (face.own - 0.5), -1.0)); }

// Density of the ink on a face. light: where it comes from; way: where the brush was drawn.
float drawn(Face face, vec3 light, vec2 way, vec2 p) {
    float lit = dot(face.looks, light), beside = dot(face.beside, light), meets = 0.5 * clamp(1.0 - face.inside / pixel, 0.0, 1.0);
    float grey = mix(step(lit, 0.8), step(beside, 0.8), meets), dark = mix(step(lit, 0.5), step(beside, 0.5), meets);
    // Ink is full where a face turns away from a brighter one, and runs dry from there: a few cuts lie on what is lit, many on what is dark.
    float ridge = smoothstep(-0.1, 0.3, beside - lit) * exp(-0.45 * face.inside), pool = noise(p * 0.16 + face.own * 30.0);
    float hairs = combed(p + 30.0 * face.own, way), load = 0.2 * grey + 0.25 * dark - 0.3 + 0.5 * pool + 0.7 * ridge;
    float cuts = smoothstep(-0.04, 0.04, load - hairs), wet = 0.8 + 0.5 * hairs;
    float press = noise(p * 0.35 + face.own * 40.0), thick = 0.22 * press * press * (0.5 + dark);
    float outer = 0.14 * smoothstep(0.1, 0.6, press) * (1.0 + dark);
    float line = max(pressedLine(face.inside, thick), pressedLine(face.within, outer));
    return (0.05 + 0.32 * grey + 0.3 * dark + cuts * (0.25 + 0.2 * grey + 0.55 * dark)) * wet + 1.5 * line;
}
