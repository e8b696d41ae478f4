in vec2 corner;
in vec3 shine;
in float spot;
out vec4 result;

void main()
{
    float a = max(0.0, 1.0 - length(corner));
    // A lamp's spot is even, with a soft rim; a bulb's haze is brightest in its middle.
    result = vec4(shine * (spot > 0.5 ? smoothstep(0.0, 0.5, a) : a * a * a * 0.7 + pow(a, 12.0) * 0.5), 0.0);
}
