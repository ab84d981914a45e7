import { isPhone } from "./phone";

/** The number on the app's icon; 0 takes it away. Launchers and browsers without one do nothing. */
export const showBadge = async (count: number): Promise<void> => {
  if (isPhone) {
    const { Badge } = await import("@capawesome/capacitor-badge");
    await Badge.set({ count });
  } else if ("setAppBadge" in navigator) await navigator.setAppBadge(count);
};
