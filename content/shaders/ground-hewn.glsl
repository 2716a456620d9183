#include "ground"

// A court lies on a black wall, and steps lead up to it: each is one pull of a loaded brush, and the nearer, the deeper.
float body(vec2 p) { return farAway; }

// What became of a flight tells courts apart.
const int whole = 0, carved = 1, ruined = 2;

int fateOf(Mark flight) {
    float chance = hash(vec2(flight.number, seed));
    return chance > 0.75 ? carved : chance > 0.5 ? ruined : whole;
}

const float first = 1.1, grows = 0.42; // of how deep they are: in units, and the logarithm of how much more each step has than the one behind it

float stepsDown(float y) { return log(1.0 + max(y, 0.0) / first) / grows; }

// Half of how far they reach.
float reach(float y, Mark flight) { return 4.5 + 2.5 * flight.other + 1.1 * y; }

// p: beside the middle of the flight, and below the floor.
float steps(vec2 p, Mark flight) {
    float far = stepsDown(p.y), number = floor(far), own = hash(vec2(number, flight.number)), high = grows * (p.y + first);
    float wide = reach(first * (exp(grows * (number + 0.6)) - 1.0), flight), pulled = p.x / wide;
    float down = (fract(far) - 0.42 - 0.14 * (1.0 - pulled * pulled)) * high; // they are worn in the middle
    float thick = high * (0.31 + 0.07 * noise(vec2(p.x * 0.5, own * 50.0)));
    float toEnd = wide * (fateOf(flight) == ruined ? 0.9 - 0.35 * number + 0.5 * own : 1.0) - p.x;
    float load = 1.15 - smoothstep(0.7 - 0.4 * own, -0.05, toEnd / wide); // it runs dry there
    return sharp(min(thick - abs(down), min(p.x + wide - 2.0 * down * down, toEnd))) * leaves(load - bristles(vec2(p.x, 1.5 * down + own * 9.0)));
}

// Beside them a low wall leads down.
float rails(vec2 p, Mark flight) {
    float side = sign(p.x), away = abs(p.x) - reach(p.y, flight) - 0.75;
    float load = 1.15 - 0.5 * noise(vec2(p.y * 0.9, side + flight.own * 30.0)) - 0.08 * p.y;
    if (fateOf(flight) == ruined && side > 0.0) load -= 2.0 * smoothstep(0.6, 1.4, p.y);
    return sharp(0.22 + 0.07 * p.y - abs(away)) * leaves(load - bristles(vec2(1.5 * p.y, 0.7 * away + side)));
}

// In the middle lies a slab with the relief of a dragon. There is a crest on his back.
float slab(vec2 p, float beside) {
    float size = 1.0 + 0.25 * p.y, far = stepsDown(p.y), aside = p.x / size - 0.7 * sin(2.4 * far);
    float dragon = 0.26 + 0.12 * sin(1.3 * far) + (aside > 0.0 ? 0.2 * fract(-6.0 * far) : 0.0) - abs(aside);
    return mix(beside, sharp(min(1.7 - abs(p.x) / size, -dragon)), sharp(2.1 * size - abs(p.x)));
}

void main() {
    begin(laid);
    Mark flight = markAt(below.x, 57.0);
    vec2 p = vec2(flight.x - 15.0 + 0.3 * depth, depth);
    float light = max(steps(p, flight), rails(p, flight));
    if (fateOf(flight) == carved) light = slab(p, light);
    finish(-0.75 * light * (1.0 - floats));
}
