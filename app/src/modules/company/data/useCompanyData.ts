import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { DataJob } from "./DataJob";

/** Long enough that the page doesn't ask again for what was loaded on the way to it. */
const freshFor = 1000;

/** The overview. It is loaded again every four seconds while a job is under way, until a load fails. */
export const useCompanyData = () => {
  // To compare thousands of devices with the last poll's takes longer than to draw the dozen in view.
  useQueryClient().setQueryDefaults(companyKeys.data, { structuralSharing: false });
  const [polls, setPolls] = useState(false);
  const overview = useLoad({
    key: companyKeys.data,
    load: ({ backend }) => CompanyApi.data(backend),
    freshFor,
    every: polls ? 4000 : rarely,
  });
  const shouldPoll = overview.error === undefined && overview.data?.jobs.some(DataJob.active) === true;
  if (shouldPoll !== polls) setPolls(shouldPoll);
  return overview;
};
