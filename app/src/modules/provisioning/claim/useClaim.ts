/*
 * Gives components a function that claims a device and resolves to whether it is new to the
 * company. A failed claim rejects before any query is invalidated or `learnClaimed` is called.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";
import type { ClaimKeys } from "../SetUpRequest";
import { ClaimApi } from "./ClaimApi";

export const useClaim = () => {
  const services = useServices();
  const queries = useQueryClient();
  return async (keys: ClaimKeys) => {
    const isNew = await ClaimApi.claim(services, keys);
    // Lists, counts and pickers all over the app lack the device.
    void queries.invalidateQueries();
    const { learnClaimed } = await import("@/modules/local_control/learnNow");
    void learnClaimed(services, keys.deviceName);
    return isNew;
  };
};
