import { useState } from "react";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { DataJob } from "./DataJob";

/** The overview. It is loaded again every four seconds while a job is under way, until a load fails. */
export const useCompanyData = () => {
  const { backend } = useServices();
  const [polls, setPolls] = useState(false);
  const overview = useLoad({
    key: companyKeys.data,
    load: () => CompanyApi.data(backend),
    every: polls ? 4000 : undefined,
  });
  const shouldPoll = overview.error === undefined && overview.data?.jobs.some(DataJob.active) === true;
  if (shouldPoll !== polls) setPolls(shouldPoll);
  return overview;
};
