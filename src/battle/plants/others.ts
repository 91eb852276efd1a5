export { banana } from './banana';
export { hg } from './hg';
export { pandas } from './pandas';
export { xiaonangua } from './xiaonangua';
export { xrq } from './xrq';
export { yingtao } from './yingtao';
