VARYING vec3 onScreen;
VARYING float light;

// The picture stands still on the screen; what does not fit of it is cut off on both sides.
void MAIN()
{
    vec2 at = onScreen.xy / onScreen.z * vec2(0.5, -0.5) * shown + vec2(0.5);
    FRAGCOLOR = vec4(texture(picture, at).rgb * light, 1.0);
}
