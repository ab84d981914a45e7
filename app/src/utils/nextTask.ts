/** Cuts long work in two, with room for a frame or a tap in between. */
export const nextTask = () => new Promise<void>((resolve) => setTimeout(resolve));
