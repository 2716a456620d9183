#include "ground"

// A court lies on a black wall, and steps lead up to it: each is one pull of a loaded brush, and the nearer, the deeper.
float body(vec2 p) { return farAway; }

// What became of its flight tells one court from the next.
const int vaulted = 0, whole = 1, ruined = 2, carved = 3;

int fateOf(Mark flight) { return int(4.0 * hash(vec2(flight.number, seed + 19.0))); }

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

// In the middle a dragon winds down, who has a crest.
float dragon(vec2 p) {
    float size = 1.0 + 0.25 * p.y, far = stepsDown(p.y), aside = p.x / size - 0.8 * sin(2.4 * far);
    float thick = 0.36 + 0.12 * sin(1.3 * far) + (aside > 0.0 ? 0.4 * pow(fract(-3.0 * far), 3.0) : 0.0);
    return sharp(thick - abs(aside)) * leaves(1.2 - bristles(vec2(2.0 * far, aside)));
}

// Where no steps are left there is a low vault, of a few large stones.
float vault(vec2 p) {
    const float radius = 9.0, stone = 0.29;
    vec2 q = vec2(p.x, radius + 2.0 - p.y);
    float turn = atan(q.x, q.y) / stone + 0.5, number = floor(turn), own = hash(vec2(number, seed)), up = length(q) - radius;
    float aside = (0.5 - abs(fract(turn) - 0.5)) * stone * length(q) - 0.13, high = number == 0.0 ? 1.0 : 0.65 + 0.2 * own;
    return sharp(min(aside, high - abs(up))) * leaves(1.2 - 0.5 * own + 0.6 * up - bristles(vec2(up, 0.6 * aside + 9.0 * own)));
}

void main() {
    begin(laid);
    Mark flight = markAt(below.x, 57.0);
    vec2 p = vec2(flight.x - 15.0 + 0.3 * depth, depth);
    float light = fateOf(flight) == vaulted ? vault(p) : max(steps(p, flight), rails(p, flight));
    if (fateOf(flight) == carved) light = mix(light, dragon(p), sharp(2.0 + 0.5 * depth - abs(p.x)));
    finish(-0.75 * light * (1.0 - floats));
}
