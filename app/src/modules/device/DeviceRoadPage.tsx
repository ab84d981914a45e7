/**
 * Draws a fixed `main` element with one word, without props.
 */
export const DeviceRoadPage = () => <main>devices</main>;
