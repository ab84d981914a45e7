import { createStore } from "zustand/vanilla";

/**
 * How many devices can be controlled without the cloud, for views that are shown before the code for that is loaded.
 */
export const localDeviceCount = createStore(() => 0);
