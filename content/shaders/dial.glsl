// A huge dial on the sky, of which only the upper half is visible: rings, marks and constellations, drawn with pale paint. Its lower edge fades out.
// uv: position from the middle, in radii of the outer ring; tint.x: that radius in world units.

float radius, pixel; // radius of the outer ring, and size of a pixel, in world units
const float inner = 0.79; // radius of the ring on which the marks stand, relative to the outer one

// Returns the paint of a line drawn by hand, from 0 to 1. off: distance from its middle; along: position on it; in world units. spent: dryness of the
// brush, from 0 to 1, when it no longer paints; own: a seed.
float line(float off, float along, float spent, float own) {
    off += 0.3 * (noise(vec2(along * 0.07, own)) - 0.5); // bent in long waves, because short ones would look like corners
    float press = noise(vec2(along * 0.22 + own, own)), thick = (0.05 + 0.15 * press * press) * (1.0 - 0.6 * spent);
    float dry = 0.25 + 0.5 * smoothstep(0.35, 0.8, noise(vec2(along * 0.3, own + 30.0))) + spent;
    float hair = 0.65 * noise(vec2(along * 0.8, off * 20.0 + own)) + 0.35 * noise(vec2(along * 3.0, off * 30.0));
    return clamp((thick - abs(off)) / pixel + 0.5, 0.0, 1.0) * smoothstep(-0.05, 0.15, hair + 0.25 - 0.75 * dry) * (0.5 + 0.45 * press);
}

// The same for a line with two ends. It is a little longer than asked for, and gets thinner at its end.
float lineBetween(float off, float along, float from, float to, float own) {
    from -= 0.5 * hash(vec2(own, 1.0));
    to += 0.7 * hash(vec2(own, 2.0));
    return line(off, along, smoothstep(to - 1.2, to, along), own) * smoothstep(from, from + 0.1, along) * step(along, to);
}

// Returns the paint of half a ring. It consists of several strokes, which don't quite meet. far: distance from the middle; size: radius of the ring;
// in world units. turn: angle in radians.
float ring(float far, float turn, float size, float own) {
    float found = 0.0, from = -0.1;
    if (abs(far - size) > 0.6) return found;
    for (float i = 0.0; i < 4.0; i++) {
        float to = min(from + 0.7 + 0.6 * hash(vec2(own, i + 5.0)), 3.3), it = own + i * 3.1;
        found = max(found, lineBetween(far - size - 0.3 * (hash(vec2(it, 7.0)) - 0.5), turn * size, from * size, to * size, it));
        from = to;
    }
    return found;
}

// Returns the paint of the marks, one for every five degrees. Every third one is longer.
float marks(float far, float turn) {
    const float apart = 3.14159 / 36.0;
    float number = floor(turn / apart + 0.5), own = number * 1.7, at = (number + 0.12 * (hash(vec2(own, 4.0)) - 0.5)) * apart;
    float end = mod(number, 3.0) == 0.0 ? 0.99 : 0.83 + 0.02 * hash(vec2(own, 6.0));
    return lineBetween((turn - at) * far + 0.03 * (far - inner * radius) * (hash(vec2(own, 9.0)) - 0.5), far, inner * radius, end * radius, own);
}

// Returns the paint of a constellation: four stars and the lines between them. p: offset from its middle in world units.
float stars(vec2 p, float own) {
    float found = 0.0;
    vec2 last = vec2(0.0);
    for (float i = 0.0; i < 4.0; i++) {
        float size = 0.1 + 0.17 * hash(vec2(own, i + 20.0));
        vec2 from = p - last;
        found = max(found, smoothstep(size, size * 0.5, length(from) + 0.12 * (noise(from * 7.0 + own) - 0.5)));
        vec2 next = last + vec2(hash(vec2(own, i)) - 0.5, hash(vec2(own, i + 10.0)) - 0.5) * vec2(6.0, 5.0), dir = next - last;
        float far = length(dir);
        dir /= far;
        float along = dot(from, dir);
        if (i < 3.0 && along > 0.4 && along < far - 0.4) found = max(found, 0.7 * line(3.0 * dot(from, vec2(-dir.y, dir.x)), along, 0.0, own + i));
        last = next;
    }
    return found;
}

void main() {
    radius = tint.x;
    pixel = fwidth(place.y);
    vec2 p = uv * radius;
    float far = length(p), turn = atan(p.y, p.x), found = marks(far, turn);
    found = max(max(found, ring(far, turn, radius, 1.0)), max(ring(far, turn, inner * radius, 2.0), ring(far, turn, 0.757 * radius, 3.0)));
    found = max(max(found, ring(far, turn, 0.537 * radius, 4.0)), max(ring(far, turn, 0.315 * radius, 5.0), ring(far, turn, 0.287 * radius, 6.0)));
    const float groups = 16.0, reach = 10.5; // constellations, and the radius of each in world units
    for (float i = 0.0; i < groups; i++) {
        float at = (i + 0.5) * 3.14159 / groups;
        vec2 from = p - vec2(cos(at), sin(at)) * radius * (mod(i, 2.0) == 0.0 ? 0.645 : 0.43);
        if (dot(from, from) < reach * reach) found = max(found, stars(from, i * 5.3));
    }
    found *= smoothstep(1.0, 9.0, p.y + 4.0 * (cloud(place * vec2(0.1, 0.3)) - 0.5));
    if (found <= 0.0) discard;
    colour = vec4(mix(paper, vec3(1.0), 0.12), 1.0) * found;
}
