VARYING vec2 at;
VARYING vec4 outline;
VARYING float strength;

// The shadows of neighbours add up to an even one.
void MAIN()
{
    vec2 inside = clamp((outline.xy - abs(at)) / outline.z * 0.5 + 0.5, 0.0, 1.0);
    inside = inside * inside * (3.0 - 2.0 * inside);
    FRAGCOLOR = vec4(0.0, 0.0, 0.0, 0.55 * strength * inside.x * inside.y);
}
