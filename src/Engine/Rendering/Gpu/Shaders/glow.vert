layout(location = 0) in vec4 disc;   // centre, radius
layout(location = 1) in vec4 light;  // colour, which corner; from 6 on those of a disc on the ground
out vec2 corner;
out vec3 shine;
out float spot;

void main()
{
    int number = int(light.w);
    spot = number > 5 ? 1.0 : 0.0;
    number %= 6;
    corner = vec2(number == 1 || number == 2 || number == 4 ? 1.0 : -1.0, number == 2 || number == 4 || number == 5 ? 1.0 : -1.0);
    shine = light.rgb;
    if (spot > 0.5)
    {
        gl_Position = viewProjection * vec4(disc.xyz + vec3(corner.x, 0.0, corner.y) * disc.w, 1.0);
        return;
    }
    vec3 back = normalize(eye.xyz - disc.xyz);
    vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), back)), up = cross(back, right);
    // A little towards the viewer, so that the bulb does not cut through it.
    gl_Position = viewProjection * vec4(disc.xyz + back * 0.3 + (right * corner.x + up * corner.y) * disc.w, 1.0);
}
