VARYING vec3 onScreen;
VARYING float light;

// Lies around the table, far out and never cut off by the far plane.
void MAIN()
{
    vec4 place = MODELVIEWPROJECTION_MATRIX * vec4(VERTEX, 1.0);
    onScreen = place.xyw;
    light = UV0.x;
    POSITION = vec4(place.xy, min(place.z, place.w * 0.99999), place.w);
}
