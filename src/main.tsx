import { bootstrapMain } from '@/app/bootstrapMain'

bootstrapMain()
