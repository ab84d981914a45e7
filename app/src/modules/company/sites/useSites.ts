/*
 * Loads the company's sites under the key that changes to sites reload, refreshed at the `rarely`
 * pace.
 */
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "../CompanyApi";

export const useSites = (enabled = true) =>
  useLoad({
    key: companyKeys.sites,
    load: ({ backend }) => CompanyApi.sites(backend),
    every: rarely,
    enabled,
  });
