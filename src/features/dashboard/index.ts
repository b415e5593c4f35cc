export { CategoriesDashboard } from './CategoriesDashboard';
