layout(location = 0) in vec4 disc;   // centre, radius
layout(location = 1) in vec4 light;  // colour, which corner
out vec2 corner;
out vec3 shine;

void main()
{
    int number = int(light.w);
    corner = vec2(number == 1 || number == 2 || number == 4 ? 1.0 : -1.0, number == 2 || number == 4 || number == 5 ? 1.0 : -1.0);
    vec3 back = normalize(eye.xyz - disc.xyz);
    vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), back)), up = cross(back, right);
    shine = light.rgb;
    // A little towards the viewer, so that the bulb does not cut through it.
    gl_Position = viewProjection * vec4(disc.xyz + back * 0.3 + (right * corner.x + up * corner.y) * disc.w, 1.0);
}
