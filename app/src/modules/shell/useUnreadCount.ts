import { useStore } from "zustand";
import { useServices } from "@/core/context/services";

/** Of the signed-in user's notifications. */
export const useUnreadCount = () => useStore(useServices().notifications.unread, ({ count }) => count);
