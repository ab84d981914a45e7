import { useQueryClient } from "@tanstack/react-query";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { DataJob } from "./DataJob";

/** Long enough that the page doesn't reload what was prefetched. */
const freshFor = 1000;

/** The overview. It is loaded again every four seconds while a job is under way, until a load fails. */
export const useCompanyData = () => {
  // To compare thousands of devices with the last poll's takes longer than to draw the dozen in view.
  useQueryClient().setQueryDefaults(companyKeys.data, { structuralSharing: false });
  return useLoad({
    key: companyKeys.data,
    load: ({ backend }) => CompanyApi.data(backend),
    freshFor,
    every: (held, error) => (!error && held?.jobs.some(DataJob.active) ? 4000 : rarely),
  });
};
