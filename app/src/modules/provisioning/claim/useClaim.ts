import { useQueryClient } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";
import type { ClaimKeys } from "../SetUpRequest";
import { ClaimApi } from "./ClaimApi";

export const useClaim = () => {
  const { backend } = useServices();
  const queries = useQueryClient();
  return async (keys: ClaimKeys) => {
    await ClaimApi.claim(backend, keys);
    // Lists, counts and pickers all over the app lack the device.
    void queries.invalidateQueries();
  };
};
