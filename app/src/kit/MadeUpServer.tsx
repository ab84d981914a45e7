/*
 * Feeds the kit from memory: one fixed device list, one services object and one query client, made
 * when the module loads and shared by whatever is rendered inside the provider.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { createStore } from "zustand/vanilla";
import { createQueryClient } from "@/core/context/queryClient";
import { ServicesProvider, type Services } from "@/core/context/services";
import { CloudStatus } from "@/utils/services/cloud/CloudStatus";

const kinds = [
  "Borewell pump",
  "Cold room",
  "Gate",
  "Greenhouse fan",
  "Street light",
  "Tank level",
  "Water meter",
];

/**
 * Index 8 gives id "d8", name "KS-20008" and label "Cold room 2" (8 % 7 = 1, floor(8 / 7) + 1 =
 * 2), and is offline because 8 % 5 = 3.
 */
const devices = Array.from({ length: 10_000 }, (_, index) => ({
  id: `d${index}`,
  name: `KS-${20_000 + index}`,
  label: `${kinds[index % kinds.length]} ${Math.floor(index / kinds.length) + 1}`,
  online: index % 5 !== 3,
}));

/**
 * The cast skips type checking, so a piece that needs another service must have it added here.
 * `get` ignores its arguments and answers with the full list.
 */
const services = {
  backend: { get: () => Promise.resolve({ devices, total: devices.length }) },
  client: { stay: new AbortController().signal },
  cloudStatus: new CloudStatus(async () => true),
  kiosk: { config: createStore(() => ({ wallMode: false })) },
  login: { state: { getState: () => ({ tokenScope: "TENANT_ADMIN" }) } },
} as unknown as Services;

const queries = createQueryClient();

/** The services that the pickers and the guard need: a signed-in user with 10,000 devices. */
export const MadeUpServer = ({ children }: { children: ReactNode }) => (
  <ServicesProvider value={services}>
    <QueryClientProvider client={queries}>{children}</QueryClientProvider>
  </ServicesProvider>
);
